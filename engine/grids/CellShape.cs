/*
 * Chooses how CellGrid places and finds cells; Square is the default.
 */
namespace Corvel.Engine;

public enum CellShape { Square, Hexagon }
