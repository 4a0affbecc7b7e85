namespace Corvel.Battle.TouchInput;

/// <summary>Something in the world that a finger can lie on. It stands beside the collider that is touched.</summary>
public interface IPhysics2DTouchListener
{
    /// <summary>Called each frame while the finger stays down, wherever it has wandered.</summary>
    void OnTouch(Touch touch);

    void OnTouchRemoved();
}
