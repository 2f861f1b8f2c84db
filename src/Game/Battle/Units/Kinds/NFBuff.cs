using System.Collections;

namespace Keepfall.Game;

/// <summary>Something that lasts on a unit and acts by itself.</summary>
public class NFBuff : NFUnit
{
    public const string MY_TAG = "buff";

    /// <summary>The unit that it is on.</summary>
    [RunTime] public NFUnitInfo? addToUnitInfo;

    public override NFUnitInfo CreateUnitInfo() => new NFBuffInfo { addToUnit = addToUnitInfo };

    public virtual void MyStart(byte clientID, int id, NFTeam? team, NFUnitInfo? creater, NFUnitInfo addToUnit, CreateUnitParam createUnitParam)
    {
        addToUnitInfo = addToUnit;
        MyStart(clientID, id, team, creater, createUnitParam);
    }
}
