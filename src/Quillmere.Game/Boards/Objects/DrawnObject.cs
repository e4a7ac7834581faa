using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Boards;

/// <summary>One thing on a board (an item, a chest, a dragon, a marker), or the same thing shown as an icon.</summary>
/// <remarks>Its place on the board is that of its root. Below the root hangs the animation target, which animations move, and below that
/// the object's own node, which they scale and turn. What no template fills is a property, so that no part of a template is taken for
/// it.</remarks>
public partial class DrawnObject : Component, IComparable
{
    public SceneObject? m_root;

    /// <summary>False keeps the object as its template has it: no root, no place among the level's objects.</summary>
    public bool isActive = true;

    /// <summary>The kind in force. Whoever creates the object sets it; it is there from the first frame on.</summary>
    public MatchObjectDefinition Definition { get; set; } = null!;

    /// <summary>What the object was created as; a placeholder for an unknown kind has none.</summary>
    public MatchObjectDefinition? OriginalDefinition { get; set; }

    public ulong m_guid { get; set; }

    public string m_guidString { get; set; } = "";

    public bool LoadedFromSave { get; set; }

    public bool CreatedDuringFreshMapLoad { get; set; }

    /// <summary>Came out of a loot orb that kept it as a whole object.</summary>
    public bool DroppedFromInstanceLoot { get; set; }

    /// <summary>Took the place of a building site.</summary>
    public bool m_justBuilt { get; set; }

    /// <summary>The purchase that a bundle chest belongs to.</summary>
    public string AssignedBundleID { get; set; } = "";

    public Component_BaseAnimTween? m_baseAnimComponent { get; set; }

    public Component_Constructible? Constructible { get; set; }

    public WorkableOn? WorkableComponent { get; set; }

    public Component_Spawner? m_spawnComponent { get; set; }

    public int m_spawnChargesLeft { get; set; }

    public Component_ProjectileLauncher? m_projectileLauncher { get; set; }

    public Component_MonsterHome? m_homeComponent { get; set; }

    private Renderer? _renderer;

    /// <summary>The level that is loaded, if any.</summary>
    public static Level? CurrentLevel => Game.Instance?.CurrentLevel;

    public SceneObject? Root => m_root;

    public ulong GUID => m_guid;

    public string GUID_String => m_guidString;

    /// <summary>The object's own renderer, or the first one below it.</summary>
    public Renderer? Renderer => _renderer ??= Get<Renderer>() ?? SceneObject.FindBelow<Renderer>(includeInactive: true);

    public Being? AsBeing => this as Being;

    public Monster? AsMonster => this as Monster;

    public Enemy? AsEnemy => this as Enemy;

    public bool IsABeing => this is Being;

    public bool IsAMonster => this is Monster;

    public bool IsAnEnemy => this is Enemy;

    public Component_BaseAnimTween? BaseAnimComponent => m_baseAnimComponent;

    /// <summary>Only for objects that are one.</summary>
    public Component_MonsterHome? Home
    {
        get
        {
            if (m_homeComponent is null)
                ErrorSink.Report(
                    "Calling the Home property on DrawnObject on an object that has it set to null. This should never be possible.");
            return m_homeComponent;
        }
    }

    /// <summary>By the order of the collection book.</summary>
    public virtual int CompareTo(object? obj)
    {
        if (obj is DrawnObject other)
            return Definition.CollectionBookSortOrder.CompareTo(other.Definition.CollectionBookSortOrder);

        if (obj is not null)
            ErrorSink.Report(
                $"Trying to use IComparable to compare DrawnObjects, but passed in a non-DrawnObject to compare: {obj}");
        return 1;
    }

    /// <summary>Lets the object step again.</summary>
    public virtual void WakeUp() => Enabled = true;

    /// <summary>Spares the object's steps until its state is set again.</summary>
    public virtual void Sleep()
    {
        if (EmberfoldAppConfig.UPDATE_OPTIMISATION_ENABLED)
            Enabled = false;
    }

    /// <summary>For the information bar.</summary>
    public virtual string GetDescriptionForInfoBar() => Definition.DescriptionShort_Base;

    public bool HasCategory(CategoryID category) => Definition?.HasCategory(category) == true;

    /// <summary>True while the object exists; otherwise the attempt to use it is reported.</summary>
    public bool Verify()
    {
        if (!IsDestroyed)
            return true;

        ErrorSink.Report("Error: DrawnObject has been destroyed (gameobject is null), "
            + "but something is attempting to access it with DrawnObject.Verify().");
        return false;
    }

    /// <summary>Kind and id, for reports.</summary>
    public override string ToString() => $"{Definition?.PrefabName ?? m_root?.Name} #{m_guid}";
}
