/*
 * Holds a yes-or-no answer, with UNSET as the default value.
 */
namespace Quillmere.Interface;

public enum YesNoUnsetID { UNSET, Yes, No }
