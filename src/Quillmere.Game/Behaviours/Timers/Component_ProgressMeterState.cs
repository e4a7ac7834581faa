using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Behaviours;

/// <summary>One of the marks in a row that shows progress by steps.</summary>
public sealed class Component_ProgressMeterState : Component, IListData
{
    public SceneObject ActiveMarker = null!;

    public bool Active
    {
        get;
        set
        {
            field = value;
            ActiveMarker.Active = value;
        }
    }

    public void SetData(object? value) => Active = value is true;
}
