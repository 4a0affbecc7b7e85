namespace Corvel.UI;

/// <summary>Shows a film over the whole screen. The music rests meanwhile, and two touches on the corner skip it.</summary>
public sealed class VideoPlayerBehavior : Component, IClientCommandExecutor
{
    const string LocalizationKeySkip = "Generic.Label.Skip", SkipSign = ">>";
    const string MusicVolumeParameterName = "VolumeMusic";

    readonly VideoClientCommandFilter _videoCommandFilter = new();

    [Inject] IocContainer _iocContainer = null!;
    [Inject] IAddressableResourceService _resourceService = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] AudioManager _audioManager = null!;
    [Inject(optional: true)] ILumoraManager? _platform = null;

    [Setting] View _screen = null!;
    [Setting] VideoPlayer _videoPlayer = null!;
    [Setting] Text _skipVideoButtonLabel = null!;

    TaskCompletionSource? _playing;
    int _skipButtonClickCount;
    bool _isGamePaused;

    /// <summary>Ends with the film, or when the player skips it.</summary>
    /// <exception cref="InvalidOperationException">Another film is running or on its way, or there is none at the address.</exception>
    /// <exception cref="OperationCanceledException">The token was cancelled. Everything is as it was before the film, then, too.</exception>
    public async Task PlayVideoWithAddressableAssetAsync(string assetPath, CancellationToken token)
    {
        if (_playing is not null) throw new InvalidOperationException("Video already playing.");
        _playing = new();
        try
        {
            using var film = await _resourceService.LoadResource<SceneObject>(assetPath, this, token);
            token.ThrowIfCancellationRequested();
            _videoPlayer.Film = film.Asset ?? throw new InvalidOperationException($"No video asset found with path {assetPath}");
            await ShowAsync(_playing.Task, token);
        }
        finally
        {
            (_playing, _videoPlayer.Film) = (null, null);
        }
        token.ThrowIfCancellationRequested();
    }

    public void StopVideo() => _playing?.TrySetResult();

    /// <summary>The first touch only says what the second will do.</summary>
    public void SkipVideo(SkipVideoClientCommand command)
    {
        _skipVideoButtonLabel.Value = _localization.Get(LocalizationKeySkip);
        if (++_skipButtonClickCount > 1) StopVideo();
    }

    protected override void OnWake() => _videoPlayer.Ended += StopVideo;

    protected override void OnAppPause(bool paused)
    {
        _isGamePaused = paused;
        WaitWhileUnseen();
    }

    protected override void OnUpdate() => WaitWhileUnseen();

    /// <summary>Nobody misses a part of the film while the game is not seen, or the menu of the platform lies over it.</summary>
    void WaitWhileUnseen()
    {
        if (!_videoPlayer.IsPlaying) return;
        if (_isGamePaused || _platform is { IsUiVisible: true }) _videoPlayer.Pause();
        else _videoPlayer.Play();
    }

    async Task ShowAsync(Task ending, CancellationToken token)
    {
        var filters = _iocContainer.GetSingleton<IClientCommandFilter>() as CompoundClientCommandFilter;
        using var cancellation = token.Register(StopVideo);
        filters?.Add(_videoCommandFilter);
        _audioManager.SetMute(MusicVolumeParameterName, true);
        (_skipButtonClickCount, _skipVideoButtonLabel.Value) = (0, SkipSign);
        _screen.Show();
        try
        {
            _videoPlayer.Play();
            BindWords();
            await ending;
        }
        finally
        {
            _videoPlayer.Stop();
            EndSounds();
            _screen.Hide();
            _audioManager.SetMute(MusicVolumeParameterName, false);
            filters?.Remove(_videoCommandFilter);
        }
    }

    /// <summary>Its march would go on over whatever comes next.</summary>
    void EndSounds()
    {
        foreach (var sound in _videoPlayer.Film!.AllInChildren<PlayAudioEvent>(includeInactive: true))
            _audioManager.Events.Stop(sound.DefinitionId, target: null, immediate: false, stopAllInstances: true);
    }

    /// <summary>Those on the button, and what the film says in the player's language.</summary>
    void BindWords()
    {
        var context = Get<DataContext>()!;
        _iocContainer.Inject(context);
        context.Initialize(new EmptyViewModel());
    }
}
