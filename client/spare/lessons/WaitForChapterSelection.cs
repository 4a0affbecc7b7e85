/*
 * Matches a chapter selection by comparing its definition id with Param1, and reports an obstacle
 * when Param1 is empty.
 */
namespace Corvel.Tutorial;

public sealed class WaitForChapterSelection : ExpectedCommandStep
{
    protected override string? FindObstacle() => Param1.Length == 0 ? "it names no chapter" : null;

    protected override bool IsExpected(IClientCommand command) => command is SelectChapterClientCommand { Chapter: { } chapter } && chapter.ChapterDefinitionId == Param1;
}
