/*
 * Stored in the database as numbers, for the status and for the mark, so the order must stay:
 * ACTIVE is 1 and EXPIRED is 3.
 */
namespace Quillmere.Economy;

public enum BundleStatus { DEACTIVE, ACTIVE, PURCHASED, EXPIRED }
