namespace Corvel.UI;

/// <summary>Hears whether a command may be sent now.</summary>
public interface IValidationListener
{
    void UpdateValidationState(bool newState);
}
