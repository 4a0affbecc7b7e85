namespace Corvel;

/// <summary>Takes the place of <see cref="GameStart"/> when the game is open already and does not answer: it tells the player.</summary>
public sealed class SecondStart : Component
{
    protected override void OnStart() => StartAsync().Forget();

    static async Task StartAsync()
    {
        var languages = Resources.Load<LanguageConfiguration>("fonts/LanguageConfiguration")!;
        var services = new IocContainer().RegisterSingleton<ILoggingService>(EngineLoggingService.Instance).RegisterSingleton<IAvailableLanguagesProvider>(languages);
        await new CorvelLocalizationStrategyProvider(services, languages).GetStrategyProvider().ExecuteStrategyAsync(EngineLoggingService.Instance, CancellationToken.None);
        ErrorCanvas.Create(services).OpenAlreadyRunning();
    }
}
