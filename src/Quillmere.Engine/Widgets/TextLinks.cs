namespace Quillmere.Engine.Widgets;

/// <summary>Makes the links in the label on its object work.</summary>
public sealed class TextLinks : Touchable
{
    public Label label = null!;

    /// <summary>Gets the id of the link that was tapped.</summary>
    public Action<string>? LinkTapped { get; set; }

    protected internal override bool IsControl => true;

    protected override void OnTap(Contact contact)
    {
        base.OnTap(contact);
        if (label.FindLink(contact.In(label.SceneObject)) is { } link)
            Handlers.Run(LinkTapped, link, this);
    }
}
