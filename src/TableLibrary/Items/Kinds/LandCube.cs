/*
 * An entity whose two interfaces each declare a bool slot.
 */
namespace DOzazuDezuded;

public sealed class LandCube : BaseEntityItem, ICanImpede, IHidden;
