namespace Corvel.UI;

/// <summary>The player's purse at the head of the home screens. It follows everything that the player does.</summary>
public sealed class ResourcesHudViewController : CorvelViewControllerBase
{
    CommandPipeline? _followed;

    public static ResourcesHudViewController? OnScreen =>
        Views.Find("General", "ResourcesHud") is [var hud, ..] ? hud.Get<ResourcesHudViewController>() : null;

    /// <summary>Keeps the numbers as they are while rewards are still flying to them.</summary>
    public bool SuppressRebind
    {
        get;
        set
        {
            if (field && !value)
                foreach (var purse in Owner.AllInChildren<PurseBinding>()) purse.CountFromShown();
            field = value;
            UpdateBinding();
        }
    }

    public override Task InitializeAsync()
    {
        // Who comes from the first fight has never seen a number here that could stay.
        if (SuppressRebind && DataContext is not null) return Task.CompletedTask;
        Follow(CommandPipeline);
        OverrideViewModel(Player.MainInventory);
        return base.InitializeAsync();
    }

    public override void ResumeState() => UpdateBinding();

    /// <summary>Nobody told it what was earned elsewhere.</summary>
    protected override void OnEnabled()
    {
        Follow(CommandPipeline);
        if (_followed is not null) UpdateBinding();
    }

    protected override void OnDisabled() => Follow(null);

    void Follow(CommandPipeline? pipeline)
    {
        _followed?.OnCommandExecuted -= OnCommandExecuted;
        _followed = pipeline;
        _followed?.OnCommandExecuted += OnCommandExecuted;
    }

    void OnCommandExecuted(IModelCommand command) => UpdateBinding();

    void UpdateBinding()
    {
        if (!SuppressRebind) Bind();
    }
}
