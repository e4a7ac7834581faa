using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Progress;

/// <summary>One of the six steps to the mystery egg.</summary>
public sealed class Component_EggBankProgressCell : Component, IListData
{
    public SceneObject Fill = null!;

    public void SetData(object? value) => Fill.Active = value is true;
}
