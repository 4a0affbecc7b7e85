namespace Corvel.Model.Battle.Ability;

/// <summary>
/// Evaluates rules that are known beforehand. A fighter has some fifty values and hits are many, so it is told only
/// those values that the rules name.
/// </summary>
sealed class KnownRulesEvaluator : ExpressionEvaluator
{
    static readonly ExpressionDataProvider Constants =
        new ExpressionDataProvider().AddEnum<FactionColor>().AddEnum<MatchType>().AddEnum<DamageCriticalityState>();

    public KnownRulesEvaluator(NamesRead namesRead)
    {
        NamesRead = namesRead;
        foreach (var name in namesRead)
        {
            if (Constants.TryGetVariable(name, out var value)) SetVariable(name, value);
        }
    }

    public NamesRead NamesRead { get; }
}
