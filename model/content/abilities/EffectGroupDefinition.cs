namespace Corvel.Model.Ged.Ability;

using Newtonsoft.Json.Linq;

/// <summary>Chooses targets and applies effects to them, one after the other.</summary>
public sealed record EffectGroupDefinition : IValidData
{
    public EffectGroupDefinition()
    {
    }

    public EffectGroupDefinition(
        TargetSelectorId targetSelectorId,
        int targetCount,
        JObject? selectorArgs,
        bool canSelectDeadTargets,
        IReadOnlyList<EffectDefinition> effectDefinitions,
        string? condition,
        bool finishExecutionEvenIfOwnerDead,
        string[]? targetPriorityFilterExpressions)
    {
        TargetSelectorId = targetSelectorId;
        TargetCount = targetCount;
        SelectorArguments = selectorArgs ?? [];
        CanSelectDeadTargets = canSelectDeadTargets;
        EffectDefinitions = effectDefinitions;
        Condition = condition;
        FinishExecutionEvenIfOwnerDead = finishExecutionEvenIfOwnerDead;
        TargetFilterPriorityExpressions = targetPriorityFilterExpressions ?? [];
        ThrowIfInvalid();
    }

    public TargetSelectorId TargetSelectorId { get; internal set; }

    public int TargetCount { get; internal set; }

    public JObject SelectorArguments { get; internal set; } = [];

    public bool CanSelectDeadTargets { get; internal set; }

    /// <summary>Null until a document supplies it; a valid group has one effect or more.</summary>
    public IReadOnlyList<EffectDefinition> EffectDefinitions { get; internal set; } = null!;

    /// <summary>A rule that must hold for the group to run.</summary>
    public string? Condition { get; internal set; }

    public bool FinishExecutionEvenIfOwnerDead { get; internal set; }

    /// <summary>Rules that rank the candidates: those who satisfy the first one are preferred, and so on.</summary>
    public IReadOnlyList<string> TargetFilterPriorityExpressions { get; internal set; } = [];

    /// <summary>Reads the arguments as the record that the selector works with, and checks it.</summary>
    public T SelectorArgumentsAs<T>() where T : IValidData =>
        ArgumentRecord.Read<T>(SelectorArguments, TargetSelectorId.ToString());

    public void ThrowIfInvalid()
    {
        TargetSelectorId.ThrowIfNotDefined(nameof(TargetSelectorId), $" at {nameof(EffectGroupDefinition)}");
        if (TargetCount <= 0) TargetCount.ThrowIfNotPositive(nameof(TargetCount), Place());
        if (EffectDefinitions is null)
            throw new ArgumentNullException(nameof(EffectDefinitions), $"{Place()} and {TargetCount} targets");
        if (EffectDefinitions.Count == 0) throw new ArgumentException("Can't have an empty enumeration.");
        for (var i = 0; i < EffectDefinitions.Count; i++)
            EffectDefinitions[i].ThrowIfInvalid();
    }

    string Place() => $" at {nameof(EffectGroupDefinition)} with {TargetSelectorId}";
}
