namespace Corvel.Common;

/// <summary>The sweep over the portraits whose abilities have become ready; its clip says whose turn it is to rise or sink.</summary>
public sealed class AbilityReadyAnimatorWithCallbacks : AnimatorWithCallbacks
{
    public Action<int>? OnAnimateCharacterPortraitUpEvent { get; set; }

    public Action<int>? OnAnimateCharacterPortraitDownEvent { get; set; }

    public void SetBool(string propertyName, bool propertyValue) => _animator!.SetBool(propertyName, propertyValue);

    /// <summary>Called by the clip.</summary>
    public void AnimateCharacterPortraitUp(int index) => OnAnimateCharacterPortraitUpEvent?.Invoke(index);

    /// <summary>Called by the clip.</summary>
    public void AnimateCharacterPortraitDown(int index) => OnAnimateCharacterPortraitDownEvent?.Invoke(index);
}
