namespace Quillmere.Services.Contexts;

/// <summary>Fills several contexts in one expression.</summary>
public sealed class ContextBuilder
{
    private ContextBuilder() { }

    public static ContextBuilder Create() => new();

    /// <summary>An existing context keeps its entries.</summary>
    public ContextDataBuilder BeginContext(string contextName)
    {
        Context.GetInstance().CreateContext(contextName);
        return new ContextDataBuilder(this, contextName);
    }
}
