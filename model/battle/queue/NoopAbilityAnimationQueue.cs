namespace Corvel.Model.Battle.Ability;

/// <summary>The queue of a battle that nobody watches.</summary>
public sealed class NoopAbilityAnimationQueue : IAbilityAnimationQueue;
