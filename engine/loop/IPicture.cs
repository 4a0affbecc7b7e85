namespace Corvel.Engine;

/// <summary>Draws the world once a frame, after everything moved: lays out what changed, then paints.</summary>
public interface IPicture
{
    void Draw(World world);
}
