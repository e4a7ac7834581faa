namespace Quillmere.Services.Factories;

/// <summary>A factory that begins with all objects of its initializer, each under its own key.</summary>
public sealed class SingletonFactory(IFactoryInitalizer<ISingletonInstance> initializer) : AbstractFactory<string, ISingletonInstance>
{
    public override bool Init(bool storeAsSingleton)
    {
        var initialized = base.Init(storeAsSingleton);
        foreach (var instance in initializer.GetAllData())
            Add(instance.GetSingletonKey(), instance);
        return initialized;
    }
}
