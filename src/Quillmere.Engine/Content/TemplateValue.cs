using System.Collections;

namespace Quillmere.Engine.Content;

/// <summary>What a template puts into a field: known when the template is read, or found in each new instance.</summary>
internal abstract class TemplateValue
{
    public abstract object? In(TemplateInstance instance);
}

internal sealed class ConstantValue(object? value) : TemplateValue
{
    public override object? In(TemplateInstance instance) => value;
}

internal sealed class ObjectValue(int index) : TemplateValue
{
    public override object? In(TemplateInstance instance) => instance.Objects[index];
}

internal sealed class ComponentValue(int index) : TemplateValue
{
    public override object? In(TemplateInstance instance) => instance.Components[index];
}

/// <summary>A list or array; each instance gets its own.</summary>
internal sealed class ListValue(Type type, Type itemType, TemplateValue[] items) : TemplateValue
{
    public override object? In(TemplateInstance instance)
    {
        if (type.IsArray)
        {
            var array = Array.CreateInstance(itemType, items.Length);
            for (var i = 0; i < items.Length; i++)
                array.SetValue(items[i].In(instance), i);
            return array;
        }

        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var item in items)
            list.Add(item.In(instance));
        return list;
    }
}

/// <summary>An object of a plain class, made anew for each instance.</summary>
internal sealed class RecordValue(Type type, (Member Member, TemplateValue Value)[] members) : TemplateValue
{
    public override object? In(TemplateInstance instance)
    {
        var record = Activator.CreateInstance(type)!;
        foreach (var (member, value) in members)
            member.Set(record, value.In(instance));
        return record;
    }
}

/// <summary>Operations of components, for a button to call in this order.</summary>
internal sealed class OperationValue((int Component, Func<object, Delegate> Bind)[] operations) : TemplateValue
{
    public override object? In(TemplateInstance instance)
    {
        Delegate? all = null;
        foreach (var (component, bind) in operations)
            all = Delegate.Combine(all, bind(instance.Components[component]));
        return all;
    }
}

/// <summary>The objects and components of one instance, in the order of the template.</summary>
internal readonly record struct TemplateInstance(SceneObject[] Objects, Component[] Components);
