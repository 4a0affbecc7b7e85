namespace Brox.Sdk;

/// <summary>Where the game service starts a session of the game.</summary>
public interface IGameEntryPoint
{
    IGameSession CreateSession(CreateSessionContext context);
}

public interface IGameEntryPoint2 : IGameEntryPoint
{
    IGameSession CreateSession(ICreateSessionContext context);
}
