namespace Corvel.Model.Battle.Ability;

using Corvel.Model.Battle.Match3;
using Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>
/// Evaluates rules that are known beforehand. A fighter has some fifty values and hits are many, so it is told only
/// those values that the rules name.
/// </summary>
sealed class KnownRulesEvaluator : ExpressionEvaluator
{
    public KnownRulesEvaluator(NamesRead namesRead)
    {
        NamesRead = namesRead;
        AddEnum<FactionColor>();
        AddEnum<MatchType>();
    }

    public NamesRead NamesRead { get; }
}
