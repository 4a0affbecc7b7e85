namespace Corvel.DevTools;

/// <summary>What the tools need of the game. Each says what is missing instead of failing somewhere.</summary>
static class RunningGame
{
    public static Bootstrapper Bootstrapper => World.Find<Bootstrapper>() ?? throw new NotThereYetException("The game is not there yet.");

    public static IocContainer Services => Bootstrapper.IocContainer;

    public static CommandPipeline Pipeline => Get<CommandPipeline>("There is no session yet.");

    public static PlayerModel Player => Get<PlayerModel>("The player is not there yet.");

    public static PlayerDiscoveryController Profiles => Get<PlayerDiscoveryController>("The player is not there yet.");

    public static IStateMachine Screens => Get<IStateMachine>("There are no screens yet.");

    public static IContentManager Content => Pipeline.ContentManager ?? throw new NotThereYetException("The content is not there yet.");

    static T Get<T>(string whatIsMissing) where T : class => Services.GetSingleton<T>() ?? throw new NotThereYetException(whatIsMissing);
}

/// <summary>Who asks a little later gets an answer.</summary>
sealed class NotThereYetException(string message) : InvalidOperationException(message);
