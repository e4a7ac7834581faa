/*
 * Checks the rules of the shared Context: when a value may be written over, and what happens when
 * a context is missing. ContextBuilder writes into the instance that Context.GetInstance returns.
 */
using NUnit.Framework;
using Quillmere.Services.Contexts;

namespace Quillmere.Tests.Services;

public class ContextTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void TheFirstWriterWinsUnlessALaterOneAsksToReplace()
    {
        // Beginning ads a second time keeps its limit. The 5 is ignored because its flag is false;
        // mode goes from 1 to 2 because its flag is true.
        ContextBuilder.Create()
            .BeginContext("ads").PutData("limit", 3, false).PutData("limit", 5, false).EndContext()
            .BeginContext("ads").PutData("mode", 1, false).PutData("mode", 2, true);

        var context = Context.GetInstance();
        Assert.That(context.GetData("ads", "limit"), Is.EqualTo(3));
        Assert.That(context.GetData("ads", "mode"), Is.EqualTo(2));

        // Forcing the override leaves ads without its earlier data.
        context.CreateContext("ads", forceOverrideFlag: true);
        Assert.That(context.ContainsData("ads", "limit"), Is.False);
    }

    [Test]
    public void WhatIsMissingIsNoErrorAndMakesNoContext()
    {
        var context = Context.GetInstance();
        // updateIfExists doesn't create a missing context, so the value is dropped.
        context.PutData("ads", "limit", 3, updateIfExists: true);
        context.CreateContext("");

        Assert.That(context.GetData("ads", "limit"), Is.Null);
        Assert.That(context.HasContext("ads") || context.HasContext("") || context.HasContext(null), Is.False);
    }
}
