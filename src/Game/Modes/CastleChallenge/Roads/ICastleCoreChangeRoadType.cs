using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>A script whose unit is told when it has been moved to another road.</summary>
public interface ICastleCoreChangeRoadType
{
    void OnChangeRoaded(RoadType oldType, RoadType newType);
}
