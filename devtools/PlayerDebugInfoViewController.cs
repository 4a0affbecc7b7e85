/*
 * Draws a panel over the game, bound to the PlayerModel, with the client, server and app versions
 * as text. Once a session's player is ready, the services are injected and the view listens to the
 * command pipeline, rebinding after commands. Its visibility is kept in Prefs and read back on
 * wake.
 */
namespace Corvel.DevTools;

/// <summary>Shows testers what the player owns and which versions they play. It stays as it was left last time.</summary>
public sealed class PlayerDebugInfoViewController : DataContextViewController, INotifyInjection, ISessionGuest, IDeveloperView
{
    const string VisibilityKey = "__playerdebuginfo";

    [Inject] CommandPipeline _commandPipeline = null!;

    /// <summary>What is shown and hidden.</summary>
    public SceneObject ToggablePanel { get; set; } = null!;

    public Text VersionText { get; set; } = null!;

    public bool IsVisible
    {
        get => ToggablePanel.ActiveSelf;
        set
        {
            ToggablePanel.SetActive(value);
            Prefs.SetInt(VisibilityKey, value ? 1 : 0);
        }
    }

    public void TogglePanelVisibility() => IsVisible = !IsVisible;

    public void OnDependencyInjectionCompleted()
    {
        // Taken off first, so that a second injection of the same pipeline leaves one subscription
        // and not two.
        _commandPipeline.OnCommandExecuted -= ShowChanges;
        _commandPipeline.OnCommandExecuted += ShowChanges;
        VersionText.Value = $"{_commandPipeline.ClientVersion}\n{_commandPipeline.ServerVersion}\n{AppInfo.Version}";
    }

    void ISessionGuest.BeforeSession(IocContainer services)
    {
    }

    void ISessionGuest.OnPlayerReady(IocContainer services)
    {
        services.Inject(this);
        InitializeDataContext(services.GetRequiredSingleton<PlayerModel>());
    }

    protected override void OnWake() => IsVisible = Prefs.GetInt(VisibilityKey) > 0;

    /// <summary>
    /// The pipeline is null until the first injection, and the object may be destroyed before that.
    /// </summary>
    protected override void OnDestroyed() => _commandPipeline?.OnCommandExecuted -= ShowChanges;

    /// <summary>The moves of a battle change nothing here.</summary>
    void ShowChanges(IModelCommand command)
    {
        if (command is not (StartTurnSwapGemsCommand or ExecuteCharacterAbilityCommand)) DataContext?.Bind();
    }
}
