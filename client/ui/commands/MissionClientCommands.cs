namespace Corvel.UI;

/// <summary>Starts the selected mission.</summary>
public sealed class InitMissionClientCommand : IClientCommand;

public sealed class InitPortalMissionClientCommand : IClientCommand
{
    public PortalMissionNode? Node { get; set; }
}

public sealed class OpenPausePopupCommand : IClientCommand;

public sealed class FleeBattleClientCommand : IClientCommand;

public sealed class ExitMissionResultsClientCommand : IClientCommand;

/// <summary>After a defeat, to make them stronger.</summary>
public sealed class MeetHeroesClientCommand : IClientCommand;

/// <summary>The same battle once more.</summary>
public sealed class RetryClientCommand : IClientCommand;
