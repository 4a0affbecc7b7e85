namespace Orlend.Sdk.Audio;

/// <summary>Sounds each time its object appears.</summary>
public sealed class PlayAudioEvent : AudioComponentBase
{
    bool _playPending;

    public string DefinitionId { get; set; } = "";

    /// <summary>It is heard from where its object is.</summary>
    public bool HasPlace { get; set; }

    protected override void OnEnabled() => _playPending = true;

    protected override void OnUpdate()
    {
        if (!_playPending) return;
        _playPending = false;
        AudioManager?.Events.Play(DefinitionId, HasPlace ? Owner : null);
    }
}
