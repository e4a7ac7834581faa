namespace Quillmere.Services.Logging;

/// <summary>Hands each line to every sink, in the order in which they were added; one sink of a class.</summary>
public sealed class PluginContainer : IPlugin
{
    private readonly List<IPlugin> _plugins = [];

    public void AddPlugin(IPlugin plugin)
    {
        ArgumentNullException.ThrowIfNull(plugin);
        if (HasPlugin(plugin.GetType()))
            throw new ArgumentException($"The plugin of {plugin.GetType().Name} is already added.");

        _plugins.Add(plugin);
    }

    public void RemovePlugin(IPlugin plugin) => _plugins.Remove(plugin);

    public void ClearPlugins() => _plugins.Clear();

    public bool HasPlugin() => _plugins.Count > 0;

    public bool HasPlugin(Type type) => GetPlugin(type) is not null;

    public IPlugin? GetPlugin(Type type) => _plugins.Find(plugin => plugin.GetType() == type);

    public void Write(LogFormatter record)
    {
        foreach (var plugin in _plugins)
            plugin.Write(record);
    }
}
