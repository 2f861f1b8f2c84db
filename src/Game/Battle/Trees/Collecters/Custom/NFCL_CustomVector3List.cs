/*
 * Holds 3D vectors that restart as a copy of vals; reading a null list stores an empty one.
 */
using System.Numerics;

namespace Keepfall.Game;

public sealed class NFCL_CustomVector3List() : ConfiguredList<Vector3>(neverNone: true);
