namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>Waits for the argument of a function: a field or a value.</summary>
public abstract class SqliteFunctionParams<T>(T parent)
{
    public T SetField(string fieldName, string? asAlias = null) => SetField(null, fieldName, asAlias);

    public T SetField(string? fieldAlias, string fieldName, string? asAlias)
    {
        Complete(Helper.ApplyFieldAlias(fieldName, fieldAlias), asAlias);
        return parent;
    }

    public T SetExpr(object? value, string? asAlias = null)
    {
        Complete(Helper.ApplyLiteral(value), asAlias);
        return parent;
    }

    public T End() => parent;

    internal abstract void Complete(string argument, string? asAlias);
}

/// <summary>A function in the list of fields.</summary>
/// <param name="parent">That list.</param>
/// <param name="apply">Takes the finished text.</param>
/// <param name="function">None leaves the argument bare.</param>
/// <param name="furtherArguments">Values that follow it.</param>
public sealed class SqliteAggregateFunctionParams<T>(T parent, Action<string> apply, string? function, IEnumerable<object> furtherArguments)
    : SqliteFunctionParams<T>(parent)
{
    private bool _isUsed;

    /// <summary>The argument is that field, or where it is null, what is set next.</summary>
    public SqliteAggregateFunctionParamsScopeNullOpr<T> IfNull(string fieldName, string? fieldAlias = null) =>
        new(this, "IFNULL", Helper.ApplyFieldAlias(fieldName, fieldAlias));

    /// <summary>The argument is that field, or null where it equals what is set next.</summary>
    public SqliteAggregateFunctionParamsScopeNullOpr<T> NullIf(string fieldName, string? fieldAlias = null) =>
        new(this, "NULLIF", Helper.ApplyFieldAlias(fieldName, fieldAlias));

    internal override void Complete(string argument, string? asAlias)
    {
        if (_isUsed)
            throw new InvalidOperationException("This method is already used.");

        _isUsed = true;
        var arguments = string.Join(", ", [argument, .. Helper.ApplyLiteralList(furtherArguments)]);
        apply(Helper.ApplyAsAlias(function is null ? argument : $"{function}({arguments})", asAlias));
    }
}

public sealed class SqliteAggregateFunctionParamsScopeNullOpr<T>(SqliteAggregateFunctionParams<T> outer, string function, string field)
    : SqliteFunctionParams<SqliteAggregateFunctionParams<T>>(outer)
{
    internal override void Complete(string argument, string? asAlias) => End().Complete($"{function}({field}, {argument})", asAlias);
}
