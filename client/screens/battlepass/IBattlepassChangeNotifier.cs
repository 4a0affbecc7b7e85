namespace Corvel.UI.Battlepass;

/// <summary>Tells screens that a pass has begun, started over or ended.</summary>
public interface IBattlepassChangeNotifier
{
    void SubscribeToChange(Action callback);

    void UnsubscribeFromChange(Action callback);
}
