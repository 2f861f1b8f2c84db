namespace Keepfall.Game;

/// <summary>Compares one kind of power: the player's from the left, the enemy's from the right.</summary>
public sealed class BigMapAttackPropertyItem : Component
{
    public Label title = null!, enemyNumber = null!;
    public Image leftLine = null!, rightLine = null!;

    public void Load(string name, float left, float right)
    {
        title.Text = name;
        leftLine.FillAmount = left + right > 0 ? left / (left + right) : .5f;
        rightLine.FillAmount = 1 - leftLine.FillAmount;
        enemyNumber.Text = right.ToString();
    }
}
