namespace Corvel;

/// <summary>Shows everything anew after a change of language or fonts.</summary>
public interface IUIReload
{
    void Reload();
}
