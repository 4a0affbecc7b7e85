namespace Brox.Sdk;

/// <summary>When a support action reaches the player.</summary>
public enum SupportExecuteState
{
    SessionLoad = 0,
    SessionOnline = 1,
}

public enum SupportCommandType
{
    /// <summary>A support command that the game itself declares.</summary>
    GameDefined = 0,

    /// <summary>The game service's own business.</summary>
    BlockPlayer = 1,
}

/// <summary>One action of customer support for the session's player.</summary>
public interface ISupportContext
{
    ILoggingService LoggingService { get; }

    ISupportService SupportService { get; }

    IInboxService InboxService { get; }

    SupportExecuteState State { get; }

    SupportCommandType CommandType { get; }

    Guid ActionId { get; }

    /// <summary>The full type name of the support command.</summary>
    string Name { get; }

    ISupportCommand GetCommand(Type commandType);
}
