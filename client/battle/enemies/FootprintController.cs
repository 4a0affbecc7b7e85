namespace Corvel.Battle;

using Corvel.Engine;

/// <summary>The coloured plate that an enemy stands on.</summary>
public sealed class FootprintController : Component;
