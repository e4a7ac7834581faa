/*
 * Tells the chain dialog which of its two headers to show.
 */
namespace Quillmere.Interface;

public enum DiscoveryMenuTypeID { Discovery, ChainInfo }
