namespace Corvel.Model.Battle.Ability;

/// <summary>One execution of one ability.</summary>
public interface IAbilityContext : IAbilitySystemContext
{
    /// <summary>Selectors keep what they have drawn under this id, because abilities re-enter.</summary>
    long ExecutionId { get; }

    IBattleEntity? PreviousBattleEntityTarget { get; set; }

    /// <summary>Starts as <see cref="GridGem.InvalidGridGem"/>.</summary>
    GridGem PreviousGridEntityTarget { get; set; }
}
