namespace Corvel.Model;

/// <summary>Makes the generators of the relics that the player can choose from after a portal battle.</summary>
public sealed class RelicOptionsGeneratorFactory;
