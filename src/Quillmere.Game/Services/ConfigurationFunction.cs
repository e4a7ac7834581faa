/*
 * Describes a method that takes nothing and answers true or false.
 */
namespace Quillmere.Services;

public delegate bool ConfigurationFunction();
