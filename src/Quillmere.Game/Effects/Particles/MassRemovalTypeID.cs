namespace Quillmere.Effects;

/// <summary>The effects that share a limit.</summary>
public enum MassRemovalTypeID { UNSET, MiscParticles, ChestParticles, OrbFloatingAnim }
