/*
 * Carries the chosen character and targets to the battle's turn order. The constructor refuses a
 * null battle, a negative index and a battle that has ended; Execute then resolves and validates
 * the battle again, checks the clock, runs the ability and gives the resulting range to
 * OnAbilityExecuted. That callback is left out of the JSON, so it must be set on the very instance
 * that is executed.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player uses a character's activated ability.</summary>
public sealed class ExecuteCharacterAbilityCommand : ModelCommand, IReadOnlyModelCommand, IAnalyzeableCommand
{
    [JsonProperty] ModelRef<IReadWriteBattleModel>? _battleModel;
    [JsonProperty] int _characterIndex;
    [JsonProperty] ManualTargetSelection _selectedTargets;

    public ExecuteCharacterAbilityCommand() { }

    public ExecuteCharacterAbilityCommand(
        IReadWriteBattleModel battleModel, int characterIndex, ManualTargetSelection selectedTargets)
    {
        battleModel.ThrowIfNull(nameof(battleModel));
        characterIndex.ThrowIfNegative(nameof(characterIndex));
        if (battleModel.HasBattleEnded)
            throw new InvalidOperationException("Execution of character ability is not allowed when battle ended");
        _battleModel = battleModel.ToRef();
        _characterIndex = characterIndex;
        _selectedTargets = selectedTargets;
    }

    /// <summary>Gets what the ability put on the animation queue.</summary>
    [JsonIgnore]
    public Action<PartialQueueRange>? OnAbilityExecuted { get; set; }

    public override void Execute(ModelCommandContext context)
    {
        var battle = _battleModel.GetValid();
        // Time can run out between creating and executing the command. The ability is then dropped
        // with a warning and OnAbilityExecuted is not called, so a caller must not count on the
        // callback. A battle without a timer passes.
        if (battle.IsTimeUp(context.Time))
        {
            context.BroxContext.LoggingService.Warn(() => "Trying to execute an ability after timer expired");
            return;
        }
        var range = battle.TurnOperationOrder.ExecuteCharacterAbility(_characterIndex, _selectedTargets);
        OnAbilityExecuted?.Invoke(range);
    }

    public void RecordProperties(IRecordable recordable) => recordable.RecordField("CharacterAbilityIndex", _characterIndex);
}
