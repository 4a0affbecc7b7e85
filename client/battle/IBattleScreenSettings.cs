namespace Corvel.Battle;

public interface IBattleScreenSettings
{
    /// <summary>Whether the screen may go dark when nobody touches it.</summary>
    void SetScreenSleepEnabled(bool isEnabled);

    /// <summary>Leaves it to the device again.</summary>
    void Reset();
}
