/*
 * Chains changes to one named context. Each call acts on the shared Context at once, so EndContext
 * commits nothing and only hands back the parent builder.
 */
namespace Quillmere.Services.Contexts;

public sealed class ContextDataBuilder(ContextBuilder contextBuilder, string contextName)
{
    private readonly Context _context = Context.GetInstance();

    public ContextDataBuilder PutData(string dataKey, object? data, bool updateIfExists)
    {
        _context.PutData(contextName, dataKey, data, updateIfExists);
        return this;
    }

    public ContextDataBuilder RemoveData(string dataKey)
    {
        _context.RemoveData(contextName, dataKey);
        return this;
    }

    public ContextBuilder EndContext() => contextBuilder;
}
