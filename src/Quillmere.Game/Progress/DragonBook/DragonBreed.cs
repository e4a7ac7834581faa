using Quillmere.Behaviours;
using Quillmere.Boards;

namespace Quillmere.Progress;

/// <summary>A breed in the dragon book.</summary>
/// <param name="id">The term that names the chain of its dragons.</param>
/// <param name="type">What its dragons are good at.</param>
/// <param name="rarity">The book shows common, rare, premium and event breeds.</param>
/// <param name="shortNameKey">The term of its name.</param>
/// <param name="sortOrder">Its place among the breeds that are as well known.</param>
public sealed record DragonBreed(string id, MonsterTypeID type, RarityID rarity, string shortNameKey, int sortOrder);
