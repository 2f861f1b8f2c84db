namespace Keepfall.Game;

/// <summary>Adds up the damage that a monster takes within some seconds.</summary>
public sealed class DamageWindow
{
    float sum, left;
    bool open;

    public void Add(float damage)
    {
        if (open) sum += damage;
    }

    /// <summary>Whether so much damage came within so many seconds; then it starts anew. Call it once a tick.</summary>
    public bool Reaches(float damage, float seconds)
    {
        if (open && sum >= damage)
        {
            open = false;
            return true;
        }
        left -= TSWorld.baseUpdateTime;
        if (open && left > 0) return false;
        open = true;
        left = seconds;
        sum = 0;
        return false;
    }
}
