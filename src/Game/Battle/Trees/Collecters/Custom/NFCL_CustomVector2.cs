/*
 * Holds a 2D vector that each reset returns to the configured val.
 */
using System.Numerics;

namespace Keepfall.Game;

public sealed class NFCL_CustomVector2 : ConfiguredValue<Vector2>;
