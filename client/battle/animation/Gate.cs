namespace Corvel.Battle.Ability.Animation;

/// <summary>Holds back what one entity suffers until the other one has come to do it.</summary>
sealed class Gate
{
    bool _isOpen;

    public void Open() => _isOpen = true;

    public Task WaitAsync(CancellationToken cancelToken) => AsyncUtilities.WaitForConditionAsync(() => _isOpen, cancelToken);
}
