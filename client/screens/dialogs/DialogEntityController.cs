namespace Corvel.UI;

/// <summary>One line of a dialog. The popup lets it enter, dims it while others speak, and may show it at once.</summary>
public abstract class DialogEntityController : Component
{
    AudioManager? _audioManager;
    string _audioSFXDefinitionId = "";

    /// <summary>Dims the line.</summary>
    public ColorizeGraphicsEffect? ColorizeGraphicsEffect { get; set; }

    /// <summary>Its least height is the room that the line takes.</summary>
    public LayoutElement? LayoutElement { get; set; }

    /// <summary>Who speaks. Stands on the popup's stage, not in the line; none: nobody is seen.</summary>
    public SceneObject? Speaker { get; set; }

    /// <summary>Its letters are still coming.</summary>
    public virtual bool IsSpeaking => false;

    /// <summary>Hidden until it is the line's turn.</summary>
    public void Init()
    {
        Owner.SetActive(false);
        Speaker?.SetActive(false);
    }

    public void SetAudioSFX(AudioManager? audioManager, string sfxDefinitionId) => (_audioManager, _audioSFXDefinitionId) = (audioManager, sfxDefinitionId);

    public virtual void SetEnterState()
    {
        Owner.SetActive(true);
        PlaySound(_audioSFXDefinitionId);
    }

    /// <summary>Shows it as it will be in the end.</summary>
    public virtual void SkipAnimation() => Owner.SetActive(true);

    /// <summary>Somebody else speaks now.</summary>
    public virtual void SetExitState()
    {
    }

    public void ApplyDimEffect() => ColorizeGraphicsEffect?.Apply();

    public void RevertDimEffect() => ColorizeGraphicsEffect?.Restore();

    /// <summary>Asks for as much room as the text needs.</summary>
    public virtual void UpdateLayoutElement()
    {
    }

    protected void PlaySound(string definitionId)
    {
        if (definitionId.Length > 0) _audioManager?.Events.Play(definitionId);
    }
}
