/*
 * Compares the SQL text that the SQLite builders and table descriptions produce with whole
 * expected strings; nothing is run against a database. SqliteQueryBuilder is driven by chained
 * calls, where a clause opens a builder of its own and End goes back to the one that opened it.
 * White space and line breaks are part of the expected texts, so a change of layout fails here
 * too.
 */
using NUnit.Framework;
using Quillmere.Saves.Stores.Sqlite;

namespace Quillmere.Tests.Saves;

public class SqlTextTests
{
    [Test]
    public void TheClausesComeInTheirOrder()
    {
        // Limit is called first and Fields near the end, so the expected order can't come from the
        // order of the calls. Limit(5, 10) gives LIMIT 5, 10, while a second number of 0 is left
        // out, as in LIMIT 1.
        var query = From("user", "u").Limit(5, 10).OrderBy().Desc("u", "score").Random().End()
            .Having().Sum("score").GreaterThan(1.5).Or().Count("id").Equals(0).Expr("age").Between(1, 9).End().End()
            .GroupBy("u", "land").Where("a", "b").Fields("land")
            .LeftJoin("camp", "c").Expr("c", "owner").Equals("u", "id").End()
            .Union().Select("guest").Limit(1, 0).End();

        Assert.That(query.GetCommandText(), Is.EqualTo(
            "SELECT land\nFROM user u\nLEFT JOIN camp c ON (c.owner = u.id)  \nWHERE \n\ta\n\tAND b \nGROUP BY \n\tu.land\n "
            + "\nHAVING \n\tSUM(score) > 1.5 OR COUNT(id) = 0 OR age BETWEEN 1 AND 9 \nORDER BY \n\tu.score DESC, RANDOM() \nLIMIT 5, 10\n"
            + "UNION\nSELECT * \nFROM guest\nLIMIT 1\n\n\n"));
        // The query already has its UNION from the chain above, so asking for another one throws.
        Assert.That(query.UnionAll, Throws.Exception.Message.EqualTo("Cannot use combined Query second time."));
    }

    [Test]
    public void ConditionsAreJoinedNestedAndQuoted()
    {
        // Not turns the operator round instead of writing NOT: greater than 2 becomes <= 2, and
        // lower or equal becomes >. An In without values opens a subquery, which needs its own
        // End.
        var query = From("t").Where()
            .Expr("a").Equals("it's").Expr("b").Not().GreaterThan(2).Expr("c").Not().EqualsOr().LowerThan(new DateTime(2020, 1, 2, 3, 4, 5))
            .Batch().Or("x", "y").Expr("d").Not().EqualsToNull().End()
            .Expr("e").In(1, 2).Expr("f").In().Select("other").End().End();

        Assert.That(query.GetCommandText(), Is.EqualTo("SELECT * \nFROM t\nWHERE \n\ta = 'it''s' AND b <= 2 AND c > '2020-01-02 03:04:05' "
            + "AND (x OR y AND d IS NOT NULL) AND e IN (1, 2) AND f IN (SELECT * \nFROM other\n\n) \n\n"));
    }

    [Test]
    public void FieldsTakeFunctionsAndCases()
    {
        var fields = From("t").Fields().Count("u", "id", "n").Sum().IfNull("score").SetExpr(0, "total").End()
            .Substr(1, 2).SetField("name").Case("kind", "k").When(1, "one").Else(false);
        Assert.That(fields.End().GetCommandText(), Does.StartWith(
            "SELECT COUNT(u.id) AS n, SUM(IFNULL(score, 0)) AS total, SUBSTR(name, 1, 2), CASE kind WHEN 1 THEN 'one' ELSE 0 END AS k\n"));

        // Length takes a single field, so the second SetField throws.
        var length = fields.Length();
        length.SetField("a");
        Assert.That(() => length.SetField("b"), Throws.Exception.Message.EqualTo("This method is already used."));
    }

    [Test]
    public void ATableDescribesAndChecksItself()
    {
        var table = new SqliteTable("t", "id", SqliteFieldType.Int);
        table.AddField("name", SqliteFieldType.String);

        Assert.That(new SqliteSchema(new SqliteSchema("db", table)).GetCreateCommands(),
            Is.EqualTo(new[] { "CREATE TABLE IF NOT EXISTS 't' ('id' INTEGER PRIMARY KEY, 'name' TEXT NOT NULL);" }));
        // REAL is read as Float, which doesn't match the String declared for name; id passes as
        // INTEGER.
        Assert.That(table.ValidateSchema([new("id", "INTEGER"), new("name", "REAL")]),
            Is.EqualTo("[SQLITE] type Float for field name in table t does not match expected type String"));
        Assert.That(new SqliteQuery("t") { condition = "x > 1", orderByFieldName = "x", limit = 10 }.GetCommandText(),
            Is.EqualTo("SELECT * FROM t WHERE x > 1 ORDER BY x ASC LIMIT 10;"));
    }

    private static SqliteQueryBuilder From(string table, string? alias = null) => new SqliteQueryBuilder().Select(table, alias);
}
