namespace Corvel;

/// <summary>Makes everything that can be heard and filmed ready.</summary>
public sealed class SoundAndVideoStrategy : IStrategy
{
    const string AddressableAudioBankPath = "MainBank";
    const string VideoPlayerPath = "ui/Cinema";

    [Inject] IocContainer _iocContainer = null!;
    [Inject] IAddressableResourceService _resourceService = null!;

    public async Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var audioManager = World.Find<AudioManager>()!;
        var bank = await _resourceService.LoadResource<AudioBank>(AddressableAudioBankPath, audioManager, CancellationToken.None);
        audioManager.Banks.Add(bank.Asset!);
        SoundSettingsHelper.SetupAudioSettings(audioManager);
        _iocContainer.RegisterSingleton(audioManager);

        World.Find<VideoPlayerBehavior>()?.Owner.DestroyNow();
        var player = Resources.Load<SceneObject>(VideoPlayerPath)!.Copy().Get<VideoPlayerBehavior>()!;
        player.Owner.SurviveSceneLoads();
        _iocContainer.Inject(player);
        _iocContainer.RegisterSingleton(player, allowOverWrite: true);
    }
}
