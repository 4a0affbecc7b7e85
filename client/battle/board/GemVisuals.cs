namespace Corvel.Battle;

using System.Numerics;
using Corvel.Engine;
using Corvel.Model.Battle.Match3;

/// <summary>Draws a gem.</summary>
public sealed class GemVisuals : Component
{
    public void Init(Gem gem, Vector3 gemSize)
    {
    }

    public void EnablePassiveVisualsIfNecessary()
    {
    }
}
