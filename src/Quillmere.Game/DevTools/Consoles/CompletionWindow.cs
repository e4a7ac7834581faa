using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.DevTools;

/// <summary>Shows as many rows of a <see cref="Completion"/> as it has room for, the selected one among them.</summary>
public sealed class CompletionWindow : Component
{
    public Label title = null!;
    public List<Label> rows = [];
    public Colour selectedColour = new(0, 1, 0, 1);

    private int _first;

    /// <summary>With the number of the name that was clicked.</summary>
    public Action<int>? Chosen { get; set; }

    /// <param name="list">None hides the window.</param>
    /// <param name="selected">-1 while another window has the selection.</param>
    public void Show(Completion? list, int selected)
    {
        SceneObject.Active = list is not null;
        if (list is null)
            return;

        _first = selected < 0 ? 0 : Math.Clamp(_first, selected - rows.Count + 1, selected);
        title.Text = list.Title;
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].SceneObject.Active = _first + i < list.Names.Length;
            rows[i].Text = rows[i].SceneObject.Active ? list.Names[_first + i] : "";
            rows[i].TextColour = _first + i == selected ? selectedColour : Colour.White;
        }
    }

    public void Click(int row) => Chosen?.Invoke(_first + row);
}
