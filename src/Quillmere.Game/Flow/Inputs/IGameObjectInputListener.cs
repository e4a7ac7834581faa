namespace Quillmere.Flow;

/// <summary>Hears what the player's finger or mouse does to its object in the world.</summary>
public interface IGameObjectInputListener
{
    void On_GameObject_Tapped();

    /// <summary>Comes in place of the second tap.</summary>
    void On_GameObject_DoubleTapped();

    /// <summary>Comes in every frame while the object is held down.</summary>
    void On_GameObject_Held();

    void On_GameObject_Released();

    /// <summary>Comes in every frame while the pointer is over the object.</summary>
    void On_GameObject_Hovered();
}
