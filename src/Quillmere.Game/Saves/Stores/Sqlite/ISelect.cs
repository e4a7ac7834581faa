namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>Has the text of a command. Nothing in the game runs one.</summary>
public interface ISqliteCommandBuilder
{
    string GetCommandText();
}

/// <summary>The clauses of a query. Each comes whole, or as a scope that adds its text when it is ended and then leads back here.</summary>
/// <typeparam name="TSelf">What a chain of calls goes on with.</typeparam>
public interface ISelect<TSelf> : ISqliteCommandBuilder
{
    TSelf Select(string tableName, string? asAlias = null);

    TSelf Fields(params IEnumerable<string> fields);

    SelectFields<TSelf> Fields();

    TSelf LeftJoin(string tableName, string? asAlias, string expression);

    ConditionalExprScope<TSelf> LeftJoin(string tableName, string? asAlias);

    TSelf RightJoin(string tableName, string? asAlias, string expression);

    ConditionalExprScope<TSelf> RightJoin(string tableName, string? asAlias);

    TSelf InnerJoin(string tableName, string? asAlias, string expression);

    ConditionalExprScope<TSelf> InnerJoin(string tableName, string? asAlias);

    TSelf CrossJoin(string tableName, string? asAlias, string expression);

    ConditionalExprScope<TSelf> CrossJoin(string tableName, string? asAlias);

    TSelf FullOuterJoin(string tableName, string? asAlias, string expression);

    ConditionalExprScope<TSelf> FullOuterJoin(string tableName, string? asAlias);

    TSelf Where(params IEnumerable<string> expressions);

    ConditionalExprScope<TSelf> Where();

    TSelf OrderBy(string fieldName, OrderType orderType);

    TSelf OrderBy(string? fieldAlias, string fieldName, OrderType orderType);

    SelectOrderBy<TSelf> OrderBy();

    TSelf GroupBy(string fieldName);

    TSelf GroupBy(string? fieldAlias, string fieldName);

    SelectGroupBy<TSelf> GroupBy();

    TSelf Having(params IEnumerable<string> expressions);

    HavingExprScope<TSelf> Having();

    TSelf Limit(int first, int? skip = null);
}

public enum OrderType { ASC, DESC }
