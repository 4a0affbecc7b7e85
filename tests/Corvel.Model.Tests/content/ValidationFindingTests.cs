/*
 * Checks how findings sort and how they print: by severity, then from the general to the
 * particular, with unset parts left out of the text.
 */
namespace Corvel.Model.Tests.Content;

public sealed class ValidationFindingTests
{
    [Fact]
    public void TheWorstFindingsComeFirstAndThenByPlace()
    {
        ValidationFinding[] expected =
        [
            ValidationFinding.CreateError("general"),
            ValidationFinding.CreateErrorForSheet("S", "whole sheet", null),
            ValidationFinding.CreateErrorForSheet("S", "a line", 3),
            ValidationFinding.CreateErrorForItem("S", "Attack", "Hero_A", "an item", 1),
            ValidationFinding.CreateWarningForSheet("S", "m", null),
            ValidationFinding.CreateInfoForSheet("S", "m", null),
        ];
        // Order is a stable sort, so two findings that compared as equal would stay reversed and
        // fail the test.
        Assert.Equal(expected, expected.Reverse().Order());
    }

    [Fact]
    public void AFindingNamesOnlyWhatItKnows() => Assert.Equal(
        "[Severity=Error Message=\"M\" SheetName=\"S\" LineNumber=4]",
        ValidationFinding.CreateErrorForSheet("S", "M", 4).ToString());
}
