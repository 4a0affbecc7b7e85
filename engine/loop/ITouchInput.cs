namespace Corvel.Engine;

/// <summary>Hands touches, keys and the interface events that follow from them to the game, first thing in a frame.</summary>
public interface ITouchInput
{
    void Deliver(World world);
}
