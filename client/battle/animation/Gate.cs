namespace Corvel.Battle.Ability.Animation;

/// <summary>Holds back what one entity suffers until the other one has come to do it.</summary>
sealed class Gate
{
    bool _isOpen;

    public void Open() => _isOpen = true;

    /// <returns>False when the battle was left before the gate opened.</returns>
    public Task<bool> WaitAsync(CancellationToken cancelToken) => AsyncUtilities.TryWaitForConditionAsync(() => _isOpen, cancelToken);
}
