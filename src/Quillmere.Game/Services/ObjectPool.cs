using Quillmere.Engine;

namespace Quillmere.Services;

/// <summary>Copies of a template that wait, switched off, below their container until somebody needs one.</summary>
public sealed class ObjectPool
{
    private readonly SceneObject _container;
    private readonly string _template;
    private readonly Queue<SceneObject> _objectsFree;

    public ObjectPool(SceneObject container, string template, int countInit)
    {
        _container = container;
        _template = template;
        _objectsFree = new Queue<SceneObject>(2 * countInit);
        for (var i = 0; i < countInit; i++)
            Return(Create());
    }

    public void Return(SceneObject copy)
    {
        _objectsFree.Enqueue(copy);
        copy.SetParent(_container);
        copy.Active = false;
    }

    /// <summary>The copy that has waited longest, switched on; a new one when none waits.</summary>
    public SceneObject Request()
    {
        if (_objectsFree.Count == 0)
            Return(Create());

        var copy = _objectsFree.Dequeue();
        copy.Active = true;
        return copy;
    }

    public T? Request<T>() where T : class => Request().Get<T>();

    private SceneObject Create() =>
        _container.Stage.Templates.Create(_template, _container)
            ?? throw new InvalidOperationException($"There is no template \"{_template}\" to pool.");
}
