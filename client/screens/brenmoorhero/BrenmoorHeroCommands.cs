namespace Corvel.UI.BrenmoorHero;

/// <summary>Everybody shall gain a level.</summary>
public sealed class LevelUpRosterClientCommand : IClientCommand;

/// <summary>The player has read about the track and wants to see it.</summary>
public sealed class ChooseBrenmoorHeroClientCommand : IClientCommand;
