namespace Corvel.UI;

/// <summary>Shows its object while a feature is open to the player.</summary>
public sealed class FeatureUnlockBinding : BindingBase
{
    [Inject] PlayerModel _player = null!;

    public FeatureUnlock FeatureUnlock { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [];

    public override void Bind() => Owner.SetActive(_player.IsFeatureUnlocked(FeatureUnlock));
}
