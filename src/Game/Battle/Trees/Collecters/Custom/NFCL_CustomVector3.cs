/*
 * Holds a 3D vector that each reset returns to the configured val.
 */
using System.Numerics;

namespace Keepfall.Game;

public sealed class NFCL_CustomVector3 : ConfiguredValue<Vector3>;
