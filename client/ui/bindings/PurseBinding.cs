namespace Corvel.UI;

/// <summary>Counts like its base, up to what the player has, to the last coin. It follows whatever is earned and paid, also above its page.</summary>
public sealed class PurseBinding : AnimatedTextFieldBinding
{
    [Inject(optional: true)] CommandPipeline? _pipeline = null;
    CommandPipeline? _followed;

    public override void Bind()
    {
        base.Bind();
        Follow();
    }

    protected override void DisplayValue(long value, Text text) => text.Value = GroupedNumber.Write(value);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Follow();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _followed?.OnCommandExecuted -= OnCommandExecuted;
        _followed = null;
    }

    /// <summary>The head of the home screens knows itself when its numbers may change.</summary>
    void Follow()
    {
        if (_followed is not null || _pipeline is null || !IsActiveAndEnabled || Owner.InParents<ResourcesHudViewController>() is not null) return;
        _followed = _pipeline;
        _followed.OnCommandExecuted += OnCommandExecuted;
    }

    void OnCommandExecuted(IModelCommand command) => BindOrLog();
}
