namespace Keepfall.Game;

/// <summary>The temporary power buff from fights on the big map.</summary>
public sealed partial class ZUserData
{
    /// <summary>In server time.</summary>
    DateTime powerBuffEnd;

    /// <summary>Keeps its value after the buff has ended, so check <see cref="GetBigMapBuffCountTime"/> too.</summary>
    public int bigMap_powerBuff { get; set; }

    /// <param name="buffData">The buff and the Unix time at which it ends, such as 15|1700000000.</param>
    public void SetBigMapBuffInfo(string buffData)
    {
        if (ZMethodTool.Split(buffData, '|', 0L) is not [var buff, var end]) return;
        bigMap_powerBuff = (int)buff;
        if (buff != 0) powerBuffEnd = GamePara.TimeStampToTime(end);
    }

    /// <summary>Strengthens a running buff without extending it, or starts a new one.</summary>
    public void UpdateBigMapPowerBuff(int add)
    {
        if (bigMap_powerBuff == 0 || GetBigMapBuffCountTime() == 0)
        {
            bigMap_powerBuff = 0;
            powerBuffEnd = GamePara.GetServerTime().AddSeconds(GamePara.bigMap_buffStillTime);
        }
        bigMap_powerBuff = Math.Clamp(bigMap_powerBuff + add, GamePara.bigMap_powerBuffRang[0], GamePara.bigMap_powerBuffRang[1]);
    }

    /// <summary>The seconds until the buff ends.</summary>
    public int GetBigMapBuffCountTime() => (int)Math.Max(0, Math.Round((powerBuffEnd - GamePara.GetServerTime()).TotalSeconds));
}
