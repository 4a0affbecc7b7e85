namespace Corvel.Model.Battle.Ability;

using System.Collections.Concurrent;

/// <summary>
/// The conditions and formulas of abilities and relics. They all stand in the content, and each battle asks for the same ones
/// again, so every text is read once.
/// </summary>
static class BattleRules
{
    static readonly ConcurrentDictionary<string, Expression> ByText = [];

    public static Expression Get(string text) => ByText.GetOrAdd(text, static text => new Expression(text, text));
}
