namespace Lumora.Games;

/// <summary>Knows the platform on which the game runs, and tells it of each frame.</summary>
public sealed class SdkProvider : Component
{
    sealed class Choice
    {
        public PlatformSdk Sdk { get; set; } = new();
    }

    static readonly PerWorld<Choice> Chosen = new();

    /// <summary>Where there is no games platform, one that offers nothing.</summary>
    public static PlatformSdk GetSdk() => Chosen.Current.Sdk;

    /// <summary>Before anybody has asked for it.</summary>
    public static void Use(PlatformSdk sdk) => Chosen.Current.Sdk = sdk;

    protected override void OnUpdate() => GetSdk().NotifyUpdate();
}
