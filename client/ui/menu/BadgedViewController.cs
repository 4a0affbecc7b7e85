namespace Corvel.UI;

/// <summary>A part of the frame around the home screens. Its doors and badges follow everything that the player does, once in the frame after it.</summary>
public abstract class BadgedViewController : CorvelViewControllerBase
{
    CommandPipeline? _followed;
    ClubBossReward? _shownPay;
    bool _isOld;

    public override Task InitializeAsync()
    {
        Follow(CommandPipeline);
        return base.InitializeAsync();
    }

    protected override void OnEnabled() => Follow(CommandPipeline);

    /// <summary>Out of sight, as in battle, nobody asks for news.</summary>
    protected override void OnDisabled() => Follow(null);

    protected override void OnUpdate()
    {
        // It comes from the club, without a command of the player.
        if (_followed is not null && BossPay is var pay && pay != _shownPay) (_shownPay, _isOld) = (pay, true);
        if (!_isOld) return;
        _isOld = false;
        Bind();
    }

    protected void BindSoon() => _isOld = true;

    void Follow(CommandPipeline? pipeline)
    {
        _followed?.OnCommandExecuted -= OnCommandExecuted;
        _followed = pipeline;
        _followed?.OnCommandExecuted += OnCommandExecuted;
    }

    void OnCommandExecuted(IModelCommand command) => BindSoon();
}
