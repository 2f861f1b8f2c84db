using System.Collections;

namespace Keepfall.Game;

/// <summary>What the player spends on levels and gets back with time.</summary>
public sealed partial class ZUserData
{
    /// <summary>The most energy for the castle challenge.</summary>
    public const int MostEnergy = 6;

    DateTime nextEnergy;
    QelRequest? energyRequest, staminaRequest;

    /// <summary>For the castle challenge.</summary>
    public int CastleChallageEnegy { get; set; }

    /// <summary>Until there is one more.</summary>
    public int CastleChallageEnegySeconds
    {
        get => Math.Max(0, (int)Math.Ceiling((nextEnergy - GamePara.GetServerTime()).TotalSeconds));
        set => nextEnergy = GamePara.GetServerTime().AddSeconds(value);
    }

    /// <summary>Waits for more energy and has the server count it. Without its answer nothing follows.</summary>
    public IEnumerator EnegyTimeTask(Action callback)
    {
        do yield return new WaitSeconds(1);
        while (CastleChallageEnegySeconds > 0);
        // Several screens may wait for the same.
        if (energyRequest is not { complate: false }) energyRequest = Load(castleChallageData is null ? "GetUserCastlePveinfo" : "CheckTiliBack", KeepEnergy);
        yield return energyRequest;
        if (energyRequest is { code: 0 }) callback();
    }

    /// <summary>The stamina of the exploration, fetched when it isn't known.</summary>
    public QelRequest GetExploreTiLi()
    {
        if (exploreTiLi is not null) return Completed(nameof(GetExploreTiLi), data: exploreTiLi);
        return staminaRequest is { complate: false } ? staminaRequest : staminaRequest = Load("CheckExploreMapTiliBack", KeepStamina);
    }

    /// <summary>Has it fetched anew when it is needed again.</summary>
    public void ClearExploreTiLi() => exploreTiLi = null;

    void KeepEnergy(object? data)
    {
        if (data is not Hashtable answer) return;
        castleChallageData ??= answer;
        foreach (var key in (ReadOnlySpan<string>)["tili", "next_time"]) castleChallageData[key] = answer.GetVal(key, 0);
        (CastleChallageEnegy, CastleChallageEnegySeconds) = (answer.GetVal("tili", 0), answer.GetVal("next_time", 0));
    }

    void KeepStamina(object? data)
    {
        exploreTiLi = data as Hashtable;
        exploreTiLi?["update_time"] = GamePara.GetServerTime();
    }
}
