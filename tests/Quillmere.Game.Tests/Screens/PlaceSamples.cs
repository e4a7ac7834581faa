/*
 * Holds samples that SampleTests finds by their attribute: Level and Camp just let three seconds
 * of the place pass, while Notice opens a one-button dialog over a level.
 */
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Tests.Screens;

internal static class PlaceSamples
{
    [Sample(Place.Level)]
    public static void Level(ScreenStage stage) => stage.Run(seconds: 3);

    [Sample(Place.Camp)]
    public static void Camp(ScreenStage stage) => stage.Run(seconds: 3);

    [Sample(Place.Level)]
    public static void Notice(ScreenStage stage) => stage.Open(ModalGeneric1ButtonDefinition.Presets.Simple1Button(
        ScriptLocalization.Get("Script/FatalFailure_Title"), ScriptLocalization.Get("Script/FatalFailure_Body")));
}
