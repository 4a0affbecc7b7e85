namespace Corvel.Client.Tests.UI.Lint;

/// <summary>What a check of files has found. Whoever has to mend it wants to read all of it: plain assertions cut long sentences.</summary>
static class Findings
{
    public static void AssertNone(IEnumerable<string> findings, string advice = "")
    {
        if (findings.ToList() is [_, ..] found) Assert.Fail($"{string.Join('\n', found)}\n{advice}".TrimEnd());
    }
}
